# Content that is made from other content. All presets share it: it doesn't depend on the compiler.
set(MADE_FOLDER ${PROJECT_SOURCE_DIR}/build/made)
add_custom_target(made-content ALL)

# make_content(NAME FROM pattern… [INTO folder] COMMAND word…): runs the command when what the files say has changed. A folder is handed
# to the command as its last word, and kept for other clones and worktrees.
function(make_content name)
    cmake_parse_arguments(PARSE_ARGV 1 "" "" "INTO" "FROM;COMMAND")
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS RELATIVE ${PROJECT_SOURCE_DIR} ${_FROM})
    list(FILTER sources EXCLUDE REGEX README)
    set(stamp ${MADE_FOLDER}/${name}.made)
    add_custom_command(OUTPUT ${stamp} DEPENDS ${sources} WORKING_DIRECTORY ${PROJECT_SOURCE_DIR} COMMENT "Making ${name}" VERBATIM
        COMMAND tools/when-changed ${stamp} "${_INTO}" ${sources} -- ${_COMMAND} ${_INTO})
    add_custom_target(make-${name} DEPENDS ${stamp})
    add_dependencies(made-content make-${name})
endfunction()

make_content(sounds FROM content/sound/* INTO ${MADE_FOLDER}/_Sound/SE COMMAND content/sound/render)
make_content(music FROM content/music/* INTO ${MADE_FOLDER}/_Sound/BGM COMMAND content/music/render)
make_content(voice FROM content/voice/*.ogg COMMAND ${CMAKE_COMMAND} -E copy_directory content/voice ${MADE_FOLDER}/_Sound/VOICE)
make_content(packages FROM tools/make-packages content/server/* content/MG/MG*.yaml content/kitchen/items/*.yaml content/menu/title/*.yaml
    content/cookbook/recipes.yaml content/Languages/*.txt
    COMMAND tools/make-packages content ${MADE_FOLDER})
